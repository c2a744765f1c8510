namespace Orvel;

/// <summary>
/// The root of a model. It knows the parts with their materials, the points for effects, and the main animation.
/// </summary>
public partial class GameModel : Component
{
    const float BlendTime = 0.12f;

    /// <summary>Its named points; null unless <see cref="GameModelStartParams.bInitTagPt"/> asked for them.</summary>
    public ModelTagPoint[]? arModelTagPt;

    public EfBind[] arEfBind = [];
    public GameModelPart[] arPart { get; set; } = [];
    public ClipPlayer? anmMain;

    /// <summary>The node's scale when the component was made.</summary>
    public Vector3 vOriScale { get; set; }
    public float fAnmFrameLenCached = 50;

    /// <summary>The clip that <see cref="StartMain"/> started last.</summary>
    public string sOldAnmName = "";
    ClipState? posed;

    protected override void OnCreated()
    {
        vOriScale = Node.LocalScale;
        arEfBind = AllBelow<EfBind>();
    }

    public virtual void DoInit(GameModelStartParams msp)
    {
        RefreshParts();
        if (msp.bEnsurePartMaterialAndAnimator)
            foreach (var part in arPart)
                part.EnsureMaterialsForRunning();
        if (msp.bRebindEfBind)
            _RebindEffBind(msp.trRebindEfPubParent);
        if (msp.bInitTagPt)
            arModelTagPt = AllBelow<ModelTagPoint>();
    }

    public virtual void RefreshParts() =>
        arPart = Array.ConvertAll(AllBelow<Renderer>(), static renderer => new GameModelPart(renderer));

    protected T[] AllBelow<T>()
        where T : class
    {
        var found = new List<T>();
        Node.AllBelow(found);
        return [.. found];
    }

    /// <summary>Replaces the material's shader by the program's own shader of the same name.</summary>
    public static void ValidateMaterialShader(Material? mtrl, ebValidatePartShaderMethod meth)
    {
        if (meth == ebValidatePartShaderMethod.dont)
            return;
        if (mtrl?.Shader is not { } old || Shader.Find(old.Name) is not { } known)
            return;

        int queue = mtrl.Queue;
        mtrl.Shader = known;
        if (meth == ebValidatePartShaderMethod.validate_and_set_renderqueue && queue != old.Queue)
            mtrl.Queue = queue;
    }

    public static void ValidateMaterialShaderForAllSubObjects(Node go, ebValidatePartShaderMethod meth)
    {
        var renderers = new List<Renderer>();
        go.AllBelow(renderers, true);
        foreach (var renderer in renderers)
        foreach (var material in renderer.SharedAll)
            ValidateMaterialShader(material, meth);
    }

    public Node? GetChild(string? sObj) => string.IsNullOrEmpty(sObj) ? null : Node.Find(sObj);

    public Node? FindBone(string sName) => GameUtils.FindChildRecursive(Node, sName);

    public ModelTagPoint? GetTagPointByName(string sName)
    {
        for (int i = 0; i < arModelTagPt?.Length; i++)
            if (arModelTagPt[i].sName == sName)
                return arModelTagPt[i];
        return null;
    }

    public void Hide() => Node.Active = false;

    public void Show() => Node.Active = true;

    public void EnableAllRigidBody() => SwitchBodies(true);

    public void DisableAllRigidBody() => SwitchBodies(false);

    void SwitchBodies(bool on)
    {
        var bodies = new List<Body>();
        Node.AllBelow(bodies, true);
        foreach (var body in bodies)
            body.Node.Active = on;
    }

    /// <summary>
    /// Moves the pieces with an <see cref="EfBind"/> out of the model and under that parent; they follow the model from
    /// there. Those whose mode is <see cref="EfBind.eBindMode.none"/> stay.
    /// </summary>
    public void _RebindEffBind(Node? trPubParent)
    {
        if (!trPubParent.IsAlive())
            return;

        arEfBind = AllBelow<EfBind>();
        foreach (var bind in arEfBind)
            if (bind.eMode != EfBind.eBindMode.none)
                bind.Node.MoveUnder(trPubParent, true);
    }

    /// <summary>Looks for a clip that the main animation lacks.</summary>
    protected virtual Clip? FindClip(string name) => null;

    public void PrepareAnimationClip(string clipname)
    {
        if (anmMain.IsAlive() && FindClip(clipname) is { } clip)
            anmMain.AddClip(clip, clipname);
    }

    /// <summary>
    /// Shows one frame of a clip. The clip does not run on by itself; only a blend from the clip before does.
    /// </summary>
    protected void PoseMain(string name, float frame, bool blend)
    {
        if (!anmMain.IsAlive() || string.IsNullOrEmpty(name))
            return;

        if (name != sOldAnmName)
            StartMain(name, blend);
        if (posed == null)
            return;

        if (!posed.On)
            anmMain.Play(name);
        posed.Speed = 0;
        posed.Time = frame / posed.Clip.Rate;
    }

    protected void StartMain(string name, bool blend)
    {
        sOldAnmName = name;
        posed = null;
        if (!anmMain.IsAlive() || string.IsNullOrEmpty(name))
            return;

        if (anmMain.Find(name) == null)
            PrepareAnimationClip(name);
        posed = anmMain.Find(name);
        if (blend)
            anmMain.Blend(name, BlendTime);
        else
            anmMain.Play(name);
    }
}
