namespace Orvel;

/// <summary>How an NPC enters the battle.</summary>
public sealed class PlayerBornEffectConf
{
    public struct PlayerMainEff
    {
        /// <summary>Seconds for which the model stays hidden.</summary>
        public float fShowDelay;
        public string? sMtrlEff;

        /// <summary>The act while the character waits; 0 for none.</summary>
        public int nWaitState;

        /// <summary>The act with which the character comes into view.</summary>
        public int nAppearState;
    }

    public struct EffectObjConf
    {
        public string file;
        public string bone_tag;
    }

    public string name = "";

    /// <summary>Name of the <see cref="CurveData"/> along which the character comes; empty for none.</summary>
    public string curve = "";

    /// <summary>
    /// Seconds from the start of the entrance to the end of the curve. While the model is still hidden, the character
    /// waits, and then skips that part of the curve.
    /// </summary>
    public float curve_duration;
    public Vector3 vOffsetStart;

    /// <summary>
    /// If true, the curve begins where the character stands, and <see cref="vOffsetStart"/> is ignored.
    /// </summary>
    public bool bAutoFitOffsetYStart;
    public PlayerMainEff modeleff;
    public EffectObjConf[] arEff = [];
    public BattleAudioEvent StartSound;
    public BattleAudioEvent EndSound;
}
