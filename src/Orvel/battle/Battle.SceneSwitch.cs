namespace Orvel;

/// <summary>The way out of a stage: back to the lobby, or on to the next stage inside the same fight.</summary>
public partial class Battle
{
    public virtual void ReturnToLobby(string sParam) { }
    public virtual void CutSceneAndEnterNewScene(int nSceneIdx, string sCutSceneRes) { }
    public virtual void OnCutSceneEnd(UICutScene? cutscene) => BattleStart();
    public void DirectGoToNextBattle() { }
    public void CutSceneStart(string sRes, object? oFps) { }
    public void CutSceneOutOnBattleStart() { }
    public void ClearMidSceneObjects() { }
    public void ForceChangeSceneModelBySceneIdx(int nSceneIdx) { }
    public void DoShowEndSceneSlowMotion() { }
}
