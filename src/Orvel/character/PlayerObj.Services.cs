namespace Orvel;

/// <summary>What acts, items, hits and scripts have a character do: projectiles, damage, sounds, lines and effects.</summary>
public partial class PlayerObj
{
    public ShootObj? CreateShoot(int nShootIdx, Vector3 vStartPos, Vector3 vDir, object? oFps, float fDamScale) => null;
    public void DestroyShootByIdx(int nShootIdx) { }
    public virtual void TriggerBattleItemLogic(BattleUsableItemConfig? uconf) { }

    /// <summary>Negative: damage, which a shield takes first.</summary>
    public void DealDamage(float delta, int reason, object? subj) { }
    public void ChangeHP(float delta, int reason, object? subj) { }

    public void PlayActAudio(PlayerActAudio actaudio) { }
    public void CloseAudioPlayer() => bEnableSound = false;
    public virtual string GetBehitAudioEvent() => "";
    public void ActScriptCall(PlayerActScriptCallConf scc, out object? ret) => ret = null;

    public void ShowDialogText(string s, float tm, int tp) { }
    public void ChangeBornEffect(string sBornEff) { }
    public EfObj? StartActEffectWParams(string sEff, object? oFps) => null;
    public void ReplaceShadow(string sRes, bool bHideOriginal) { }
    public void ShakeBody(float fDuration, float x, float y, float interval) { }
}
