namespace Orvel;

/// <summary>
/// One afterimage: fades, changes its size, and is destroyed. Slow motion in a battle does not slow it down.
/// </summary>
public sealed class PlayerGhost : Component
{
    public enum STYLE
    {
        S_ALPHA_COLOR,
        S_ALPHA_COLOR_TEX,
    }

    public enum HIDEPART
    {
        HP_NONE,
        HP_BODY,
        HP_WEAPON,
    }

    // The shaders of afterimages spell it in lower case, unlike all others.
    static readonly int idColor = Shader.Id("_color");

    [NotData]
    public Vector3 vOriScale = Vector3.One;

    [NotData]
    public PlayerGhostStartParam? mStartParam;

    [NotData]
    public float fTimeEllaps;

    [NotData]
    public bool m_bIsPlaying;

    /// <summary>The materials that were made for this copy; null for a renderer that is inactive.</summary>
    [NotData]
    public Material?[] m_aMaterial = [];

    public int m_iNumMaterial => m_aMaterial.Length;

    public void OnStart()
    {
        m_aMaterial = [];
        m_bIsPlaying = false;
    }

    /// <summary>
    /// Destroys a copy without renderers. Despite its name it hides nothing; <paramref name="eHide"/> is ignored.
    /// </summary>
    public void CheckHidePart(int eHide)
    {
        if (Node.Below<Renderer>(true) == null)
            Engine.Destroy(Node);
    }

    /// <summary>Starts to fade. <paramref name="trSrc"/> is the model of which this is a copy.</summary>
    public void Play(PlayerGhostStartParam gsp, Node trSrc)
    {
        mStartParam = gsp;
        vOriScale = Node.LocalScale;
        var renderers = new List<Renderer>();
        Node.AllBelow(renderers);
        if (renderers.Count == 0)
        {
            Engine.Destroy(Node);
            return;
        }
        Paint(renderers, gsp.eStyle);
        m_bIsPlaying = true;
        fTimeEllaps = 0;
        Node.LocalScale = vOriScale * gsp.fScaleStart;
        if (!string.IsNullOrEmpty(gsp.sAnm))
            Pose(gsp, trSrc.Get<ClipPlayer>());
        SetColor(gsp.cStart);
    }

    void Paint(List<Renderer> renderers, int style)
    {
        m_aMaterial = [];
        if (style == (int)STYLE.S_ALPHA_COLOR)
        {
            var flat = new Material(Shader.Find("Player/Alpha Color"));
            m_aMaterial = [flat];
            foreach (var renderer in renderers)
                renderer.Shared = flat;
        }
        if (style != (int)STYLE.S_ALPHA_COLOR_TEX)
            return;

        var shader = Shader.Find("Player/Alpha Color Ori");
        m_aMaterial = new Material?[renderers.Count];
        for (int i = 0; i < renderers.Count; i++)
        {
            var renderer = renderers[i];
            if (!renderer.Active)
                continue;

            var pictured = new Material(shader);
            if (renderer.Shared is { } old)
            {
                pictured.MainTexture = old.MainTexture;
                pictured.MainOffset = old.MainOffset;
                pictured.MainScale = old.MainScale;
            }
            renderer.Own = pictured;
            m_aMaterial[i] = pictured;
        }
    }

    void Pose(PlayerGhostStartParam gsp, ClipPlayer? source)
    {
        if (source == null || Node.Get<ClipPlayer>() is not { } player)
            return;

        player.RemoveClip(gsp.sAnm);
        if (source.GetClip(gsp.sAnm) is not { } clip)
            return;

        player.AddClip(clip, gsp.sAnm);
        player.Play(gsp.sAnm);
        var state = player.Find(gsp.sAnm)!;
        state.Speed = 0;
        state.Time = gsp.fAnmFrame / PlayerDef.PLAYER_ANM_FPS;
        player.Sample();
    }

    void SetColor(Color color)
    {
        foreach (var material in m_aMaterial)
            material?.Set(idColor, color);
    }

    protected override void OnStep()
    {
        if (!m_bIsPlaying || mStartParam is not { } start)
            return;

        fTimeEllaps += Clock.Delta;
        if (start.fLifeTime <= 0 || fTimeEllaps > start.fLifeTime)
        {
            Engine.Destroy(Node);
            return;
        }
        float t = fTimeEllaps / start.fLifeTime;
        SetColor(Color.Lerp(start.cStart, start.cEnd, t));
        Node.LocalScale = vOriScale * Num.Lerp(start.fScaleStart, start.fScaleEnd, t);
    }
}
