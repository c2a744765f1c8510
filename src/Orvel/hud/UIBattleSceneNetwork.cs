namespace Orvel;

/// <summary>A line of the HUD into which scripts can write the state of the connection.</summary>
public sealed class UIBattleSceneNetwork : Component
{
    public static UIBattleSceneNetwork? mCurTestMS;

    static UIBattleSceneNetwork() => StaticState.Register(() => mCurTestMS = null);

    public UITextLocalize? ltxtStatus;

    public static UIBattleSceneNetwork? GetCurrent() => mCurTestMS.IsAlive() ? mCurTestMS : null;

    protected override void OnCreated() => mCurTestMS = this;

    public void ShowStatus(string s) => ltxtStatus.Write(s);

    // These do nothing, and are kept for scripts.
    public void OnClientMode() { }

    public void OnServerMode() { }
}
