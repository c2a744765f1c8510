namespace Orvel;

/// <summary>One state of a weapon. Frames count from its start.</summary>
public sealed class WeaponActStateConf
{
    public int idx;
    public WeaponActAnmConf anm;
    public readonly List<WeaponActShootConf> lstShoot = [];
    public readonly List<WeaponActEffectConf> lstEff = [];
    public readonly List<WeaponActAudioConf> lstAudio = [];
    public readonly List<WeaponActCamShake> lstCamShake = [];
    public readonly List<WeaponActScriptCall> lstCall = [];
}
