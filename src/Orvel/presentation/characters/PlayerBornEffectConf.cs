namespace Orvel;

/// <summary>How an NPC enters the fight.</summary>
public sealed class PlayerBornEffectConf
{
    public struct PlayerMainEff
    {
        /// <summary>Seconds for which the model stays hidden.</summary>
        public float fShowDelay;
        public string? sMtrlEff;

        /// <summary>Acts while it waits and when it comes into view; 0 for none.</summary>
        public int nWaitState;
        public int nAppearState;
    }

    public struct EffectObjConf
    {
        public string file;
        public string bone_tag;
    }

    public string name = "";

    /// <summary>The way that the character takes to its place; empty without one.</summary>
    public string curve = "";
    public float curve_duration;
    public Vector3 vOffsetStart;

    /// <summary>The way begins where the character stands, whatever the offset says.</summary>
    public bool bAutoFitOffsetYStart;
    public PlayerMainEff modeleff;
    public EffectObjConf[] arEff = [];
    public BattleAudioEvent StartSound;
    public BattleAudioEvent EndSound;
}
