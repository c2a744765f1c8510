namespace Orvel;

// A parameter of type object takes a node, or a component, which stands for its node. If the argument is null or
// destroyed, the method returns null.
public static partial class GameUtils
{
    static readonly List<Component> _lstRet = [];

    /// <summary>The node itself or the first below it with that name, depth first.</summary>
    public static Node? FindChildRecursive(Node? tr, string name)
    {
        if (!tr.IsAlive())
            return null;
        if (tr.Name == name)
            return tr;

        for (int i = 0; i < tr.ChildCount; i++)
            if (FindChildRecursive(tr.Child(i), name) is { } found)
                return found;
        return null;
    }

    public static Component? GetComponentInChild(object? obj, string path, string typename) =>
        ReflectionUtils.GetTypeByName(typename) is { } type ? NodeOf(obj)?.Find(path)?.Get(type) : null;

    public static T? GetComponentInChild<T>(Node? tr, string path)
        where T : class => NodeOf(tr)?.Find(path)?.Get<T>();

    public static Component? GetComponent(object? obj, string typename) =>
        ReflectionUtils.GetTypeByName(typename) is { } type ? NodeOf(obj)?.Get(type) : null;

    /// <summary>
    /// The first component of that type on the object's node or below it; inactive nodes are skipped.
    /// </summary>
    public static Component? FindComponentInChild(object? obj, string typename) =>
        ReflectionUtils.GetTypeByName(typename) is { } type ? NodeOf(obj)?.Below(type) : null;

    /// <summary>
    /// All components of that type on the object's node and below it; empty if the object is neither a node nor a
    /// component.
    /// </summary>
    public static Component[]? GetComponentsInChildren(object? obj, string typename, bool bIncludeInActive)
    {
        if (obj == null || (obj is EngineObject o && !o.IsAlive()))
            return null;
        if (ReflectionUtils.GetTypeByName(typename) is not { } type)
            return null;

        _lstRet.Clear();
        NodeOf(obj)?.AllBelow(_lstRet, bIncludeInActive);
        _lstRet.RemoveAll(c => !type.IsInstanceOfType(c));
        return [.. _lstRet];
    }

    /// <summary>The nearest component of that type above the object's node, which is not searched itself.</summary>
    public static Component? GetComponentInParent(object? obj, string typename) =>
        ReflectionUtils.GetTypeByName(typename) is { } type ? NodeOf(obj)?.Above(type) : null;

    public static T? GetComponentInParent<T>(Node? tr)
        where T : class => NodeOf(tr)?.Above<T>();

    /// <summary>
    /// The path that leads from the ancestor down to the node; empty if trParent is no ancestor of it.
    /// </summary>
    public static string GetTransformRelativePath(Node trParent, Node trFind)
    {
        string path = "";
        for (var node = trFind; node != null; node = node.Parent)
        {
            if (node == trParent)
                return path;

            path = path == "" ? node.Name : $"{node.Name}/{path}";
        }
        return "";
    }

    public static string GetComponentPathFromRoot(Component comp)
    {
        string path = comp.Node.Name;
        for (var node = comp.Node.Parent; node != null; node = node.Parent)
            path = $"{node.Name}/{path}";
        return path;
    }

    public static void SetLayerRecursive(Node root, int layer)
    {
        root.Layer = layer;
        for (int i = 0; i < root.ChildCount; i++)
            SetLayerRecursive(root.Child(i), layer);
    }

    public static void SetRenderQRecursive(Node root, int rq)
    {
        var renderers = new List<Renderer>();
        root.AllBelow(renderers, inactive: true);
        foreach (var renderer in renderers)
            if (renderer.Own is { } material)
                material.Queue = rq;
    }

    /// <summary>
    /// Sets the node and everything below it active or inactive: children before their parent, the last child first.
    /// Components that react to this may change the tree meanwhile.
    /// </summary>
    public static void SetActiveRecursive(Node target, bool bActive)
    {
        for (int i = target.ChildCount - 1; i >= 0; i--)
            if (i < target.ChildCount)
                SetActiveRecursive(target.Child(i), bActive);
        target.Active = bActive;
    }

    /// <summary>Moves the node without its children. Works only if the node is neither rotated nor scaled.</summary>
    public static void MoveParentOnlyByLocalPos(Node trParent, Vector3 vOffset)
    {
        var back = vOffset * trParent.LocalScale;
        trParent.LocalPosition += vOffset;
        for (int i = 0; i < trParent.ChildCount; i++)
            trParent.Child(i).LocalPosition -= back;
    }

    public static void AlignPosition(Component? comp_subject, Component? comp_dest)
    {
        if (comp_subject.IsAlive() && comp_dest.IsAlive())
            comp_subject.Node.Position = comp_dest.Node.Position;
    }

    public static Component? AddComponent(object? obj, string compname)
    {
        if (NodeOf(obj) is not { } node)
            return null;
        if (ReflectionUtils.GetTypeByName(compname) is { } type && type.IsSubclassOf(typeof(Component)))
            return node.Add(type);

        LogMgr.LogError(LogMgr.LOG_FUNCTION, $"AddComponent: no component is called {compname}");
        return null;
    }

    public static void ComponentDestroy(Component? comp) => Engine.Destroy(comp);

    /// <summary>Starts the state and shows its pose at once.</summary>
    public static void PlayAnimator(Animator? anm, string sName, float fNormalizedTime)
    {
        if (!anm.IsAlive())
            return;

        anm.Play(sName, fNormalizedTime);
        anm.Advance(0);
    }

    /// <summary>Seconds of the longest clip now playing, at least 0.1.</summary>
    public static float AnimatorGetClipTime(Animator? ant)
    {
        var clips = new List<Clip>();
        if (ant.IsAlive())
            ant.CurrentClips(clips);
        float longest = 0.1f;
        foreach (var clip in clips)
            longest = MathF.Max(longest, clip.Length);
        return longest;
    }

    public static void GetCurveTimeBound(Curve cv, out float min, out float max)
    {
        min = cv.Count > 0 ? cv.Key(0).Time : 0;
        max = cv.Count > 0 ? cv.Key(cv.Count - 1).Time : 0;
    }

    /// <summary>A rough estimate of how many particles the system shows at once.</summary>
    public static int EstimateParticleSystemMaxParticle(Particles psys)
    {
        static float Upper(FloatRange range) => MathF.Max(range.Low, range.High);
        if (!psys.Emitting)
            return 0;
        if (psys.RateOverDistanceFactor > 0 && Upper(psys.RateOverDistance) > 0)
            return psys.MaxCount;

        float count = MathF.Ceiling(Upper(psys.RateOverTime) * psys.RateOverTimeFactor * Upper(psys.StartLifetime));
        for (int i = 0; i < Math.Min(psys.Bursts.Count, 100); i++)
            count += Upper(psys.Bursts[i].Count);
        return (int)MathF.Min(MathF.Ceiling(count), psys.MaxCount);
    }

    /// <summary>Always empty: content comes from bundles, so there is no folder to look into.</summary>
    public static EngineObject[] LoadAllAssetsInDir(string sDir, bool bIterateInSubDirs) => [];

    public static TweenPosition BeginTweenPosition(Node go, float duration, Vector3 vpos, bool bWorldSpace) =>
        TweenPosition.Begin(go, duration, vpos, bWorldSpace);

    public static TweenPositionPara BeginTweenPositionPara(
        Node go,
        float duration,
        Vector3 vpos,
        Vector3 vmidoffset,
        bool bWorldSpace
    ) => TweenPositionPara.Begin(go, duration, vpos, vmidoffset, bWorldSpace);

    public static TweenTransform BeginTweenTransform(Node go, float duration, Node trFrom, Node trDest) =>
        TweenTransform.Begin(go, duration, trFrom, trDest);

    public static TweenAlpha BeginTweenAlpha(Node go, float duration, float fEnd) =>
        TweenAlpha.Begin(go, duration, fEnd);

    /// <summary>Opens web pages and nothing else.</summary>
    public static void OpenURL(string url)
    {
        LogMgr.Log(LogMgr.LOG_FUNCTION, $"GameUtils.OpenURL:{LogMgr.HideSecrets(url)}");
        if (
            Uri.TryCreate(url, UriKind.Absolute, out var uri)
            && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp)
        )
            Engine.Current?.Platform.OpenUrl(uri.AbsoluteUri);
        else
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"OpenURL: \"{LogMgr.HideSecrets(url)}\" is no web address");
    }

    public static string GetDeviceModel() => Engine.Current?.Platform.DeviceModel ?? "";

    public static void APPStoreReview() => LogMgr.Log(LogMgr.LOG_FUNCTION, "APPStoreReview");

    static Node? NodeOf(object? obj) =>
        obj switch
        {
            Node node when node.IsAlive() => node,
            Component c when c.IsAlive() => c.Node,
            _ => null,
        };
}
