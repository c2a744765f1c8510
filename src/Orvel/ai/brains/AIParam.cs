namespace Orvel;

/// <summary>How a built-in brain fights: one row of the table "AIParam".</summary>
public sealed partial class AIParam
{
    public string id = "";

    /// <summary>
    /// "PVP" fights like a player and ignores the rest of the row; anything else is the brain of ordinary enemies.
    /// </summary>
    public string brain = "";
    public IdleParam mIdleParam;
    public ApproachParam mApproachParam;
    public PreAttackParam mPreAttackParam;
    public PreSpecAttackParam mPreSpecAttackParam;
    public readonly AttackParam[] arAttParam = new AttackParam[3];
    public HitProcParam mHitProcParam;

    /// <summary>An act that is played once at the start; 0 for none.</summary>
    public int nBornState;

    /// <summary>Replaces <see cref="PlayerAI.fUpdateInterval"/>; 0 keeps the default.</summary>
    public float fUpdateInterval;
    public InitCountDown[] arInitCountDown = [];

    public struct IdleParam
    {
        public float AlarmRange;
        public float RoamRange;
        public float WaitProb;
    }

    public struct ApproachParam
    {
        /// <summary>
        /// How the brain approaches its target: "circle", "point" or "axisz"; anything else goes straight after it.
        /// </summary>
        public string sMoveType;
        public float fMoveStepInterval;
        public float RandomMoveProb;

        /// <summary>How far a step aside goes at most, along x and z.</summary>
        public Vector2 RandomMoveRange;
        public float WaitProb;
        public float WaitTime;
        public ValueRange MoveDestX;
        public float MoveDestZ;

        /// <summary>No brain reads it.</summary>
        public float MoveToPlayerBackProb;
        public float AttackCheckInterval;
    }

    public struct PreAttackParam
    {
        public float AbortProb;
        public float WaitProb;
        public float WaitTime;
    }

    public struct PreSpecAttackParam
    {
        /// <summary>The attack comes only at or below this fraction of the maximum HP.</summary>
        public float fHPRatio;
        public float fReqFury;
        public AttackParam AttParam;
    }

    public struct AttackParam
    {
        public float fCD;

        /// <summary>The distance to the target must be above the first value, and at most the second.</summary>
        public ValueRange AttackDist;

        /// <summary>How likely the attack is: a weight for ordinary attacks, a probability for all others.</summary>
        public float fProb;
        public int nActParam;

        /// <summary>The fury that an answer to a hit needs; other attacks ignore it.</summary>
        public float fReqFury;

        /// <summary>Added to the character's fury when it attacks; below 0 to spend some.</summary>
        public float fDecFury;
    }

    public struct HitProcParam
    {
        public float WaitProb;
        public ValueRange WaitTime;
        public AttackParam StandAttack;
        public AttackParam StandUpInstantAttack;
        public AttackParam GroundInstantAttack;
        public AttackParam HitFlyInstantAttack;

        /// <summary>
        /// When the character's fury reaches this, it gets <see cref="TriggerFuryUstate"/>; 0 for never.
        /// </summary>
        public float fTriggerFury;
        public float fTriggerDecFury;
        public UstateTriggerList TriggerFuryUstate;
    }

    public struct InitCountDown
    {
        public int act;
        public float cd;
    }

    public struct UstateTrigger
    {
        public int id;
        public float dur;
        public float str;
        public int stack;

        /// <summary>
        /// Reads "id,duration", optionally followed by ",strength" and ",stacks", which are 1 if missing. With any
        /// other number of parts, all fields are 0.
        /// </summary>
        public void Parse(string s)
        {
            this = default;
            string[] parts = s.Split(',');
            if (parts.Length is < 2 or > 4)
                return;

            id = GameUtils.String2Int(parts[0]);
            dur = GameUtils.String2Float(parts[1]);
            str = parts.Length > 2 ? GameUtils.String2Float(parts[2]) : 1;
            stack = parts.Length > 3 ? GameUtils.String2Int(parts[3]) : 1;
        }

        public readonly UstateStartParam GetUsStartParam() => new(id, dur, str, stack, default);
    }

    public struct UstateTriggerList
    {
        public UstateTrigger[] arUs;

        public void Parse(string s)
        {
            string[] pieces = s.Split(';');
            arUs = new UstateTrigger[pieces.Length];
            for (int i = 0; i < pieces.Length; i++)
                arUs[i].Parse(pieces[i]);
        }
    }
}
