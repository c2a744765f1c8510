namespace Orvel;

/// <summary>One state of a pet: its clip, and the events at its frames.</summary>
public sealed class PetStateConf
{
    public int idx;

    /// <summary>The length; a second has 50 frames.</summary>
    public float frame;

    /// <summary>Whether the pet is put on the ground when the state starts.</summary>
    public bool stickground;
    public PetAnmConf anm;
    public readonly List<PetShootConf> lstShoot = [];
    public readonly List<PetEffectConf> lstEff = [];
    public readonly List<PetAudioConf> lstAudio = [];
    public readonly List<PetSkillUstate> lstSkUstate = [];
    public readonly List<PetCamShake> lstCamShake = [];
    public readonly List<PetHide> lstHide = [];
    public readonly List<PetScriptCall> lstCall = [];
    public readonly List<PetStateSwitch> lstStateSwitch = [];
}
