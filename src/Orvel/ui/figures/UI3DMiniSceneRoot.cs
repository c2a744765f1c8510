namespace Orvel;

/// <summary>Shows one small 3D scene at a time, below its own node.</summary>
public sealed class UI3DMiniSceneRoot : Component
{
    static UI3DMiniSceneRoot? cur;

    static UI3DMiniSceneRoot() => StaticState.Register(() => cur = null);

    /// <summary>
    /// Null if no scene is shown, or if the root of the shown one has no <see cref="UI3DMiniScene"/>.
    /// </summary>
    [NotData]
    public UI3DMiniScene? mCurScene;

    Node? shown;

    /// <summary>The root that was created last, unless it is gone.</summary>
    public static UI3DMiniSceneRoot? GetCur() => cur;

    protected override void OnCreated() => cur = this;

    protected override void OnRemoved()
    {
        if (cur == this)
            cur = null;
    }

    public UI3DMiniScene? CreateMiniScene(string res)
    {
        ClearMiniScene();
        if (UIFormRes.LoadUIObjectFromBundle("MiniScene", res, Node) is not { } made)
            return null;

        made.Active = true;
        made.MoveUnder(Node, keepWorld: false);
        made.LocalPosition = Vector3.Zero;
        made.LocalRotation = Quaternion.Identity;
        made.LocalScale = Vector3.One;
        shown = made;
        return mCurScene = made.Get<UI3DMiniScene>();
    }

    public void ClearMiniScene()
    {
        if (shown.IsAlive())
            Engine.Destroy(shown);
        mCurScene = null;
    }
}
