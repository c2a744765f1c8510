namespace Orvel;

/// <summary>
/// The root of a model. It gives access to the renderers with their materials, to the named points, and to the main
/// animation.
/// </summary>
public partial class GameModel : Component
{
    const float BlendTime = 0.12f;

    /// <summary>
    /// The model's named points; null unless <see cref="GameModelStartParams.bInitTagPt"/> asked for them.
    /// </summary>
    public ModelTagPoint[]? arModelTagPt;

    public EfBind[] arEfBind = [];
    public GameModelPart[] arPart { get; set; } = [];
    public ClipPlayer? anmMain;

    /// <summary>The node's scale when the component was made.</summary>
    public Vector3 vOriScale { get; set; }
    public float fAnmFrameLenCached = 50;

    /// <summary>The clip that <see cref="StartMain"/> was asked for last.</summary>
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
    /// Moves the nodes with an <see cref="EfBind"/> out of the model, under <paramref name="trPubParent"/>. The
    /// <see cref="EfBind"/> can still make them follow the model from there. Nodes whose mode is
    /// <see cref="EfBind.eBindMode.none"/> stay in the model.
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

    /// <summary>Looks for a clip that the main animation does not have yet; null if there is none.</summary>
    protected virtual Clip? FindClip(string name) => null;

    public void PrepareAnimationClip(string clipname)
    {
        if (anmMain.IsAlive() && FindClip(clipname) is { } clip)
            anmMain.AddClip(clip, clipname);
    }

    /// <summary>
    /// Shows one frame of a clip, and holds it. With <paramref name="blend"/>, the clip that was shown before blends
    /// into it.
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
