namespace Orvel;

/// <summary>The curtain between two stages of one battle.</summary>
public sealed class UICutScene : Component
{
    const string Bundle = "UICutScene";

    static UICutScene? mCurUI;
    public UICutSceneEff? effCutScene;
    public string sCutSceneRes { get; private set; } = "";

    static UICutScene() => StaticState.Register(() => mCurUI = null);

    public static UICutScene? Cur => mCurUI.IsAlive() ? mCurUI : null;

    protected override void OnCreated() => mCurUI = this;

    protected override void OnRemoved()
    {
        if (mCurUI == this)
            mCurUI = null;
    }

    /// <summary>Loads the curtain of that name. If there is none, closing and opening end at once.</summary>
    public void CreateRes(string name)
    {
        if (effCutScene.IsAlive() && effCutScene.Node.Name == name)
            return;

        ReleaseRes();
        sCutSceneRes = name;
        if (UIScriptInterface.LoadFromBundle(Bundle, name, Node) is not { } made)
            return;

        made.Name = name;
        effCutScene = made.Get<UICutSceneEff>();
    }

    public void ReleaseRes()
    {
        if (effCutScene.IsAlive())
            Engine.Destroy(effCutScene.Node);
        effCutScene = null;
    }

    /// <summary>Closes the curtain that <see cref="CreateRes"/> has loaded.</summary>
    public IEnumerator<Wait> crCutSceneIn()
    {
        if (effCutScene is not { ant: { } ant } curtain || !curtain.IsAlive() || !ant.IsAlive())
            yield break;

        ant.Play("FadeIn", 0);
        yield return Wait.Seconds(curtain.fUICutSceneEnterTime);
    }

    /// <summary>Opens the curtain, and then destroys it.</summary>
    public IEnumerator<Wait> crCutSceneOut()
    {
        if (effCutScene is { ant: { } ant } curtain && curtain.IsAlive() && ant.IsAlive())
        {
            ant.Play("FadeOut", 0);
            yield return Wait.Seconds(curtain.fUICutSceneExitTime);
        }
        ReleaseRes();
    }
}
