namespace Orvel;

/// <summary>Makes a character half transparent while a ustate makes it invincible. Not registered by default.</summary>
public sealed class PlayerMaterialInput_Invincipal(PlayerObj? player) : IPlayerMaterialInput
{
    public readonly PlayerObj? mPlayer = player;
    public Color clTransp = new(1, 1, 1, 0.5f);
    public float fTime;

    public void DoUpdate(float tm) => fTime = Enabled() ? fTime + tm : 0;

    public string Name() => "Invincipal";

    public int Priority() => 12;

    public bool Enabled() => mPlayer.IsAlive() && mPlayer.mUstateMgr is { mUstateAttr.bInvincipal: true };

    public float Duration() => 999;

    public float Time() => fTime;

    public int EffectType() => (int)ePlayerMaterialEffectType.transparent;

    public Color GetColor(int i) => clTransp;
}
