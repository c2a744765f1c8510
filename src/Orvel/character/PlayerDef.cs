namespace Orvel;

/// <summary>Constants and small rules about characters. Scripts may change the static fields.</summary>
public static class PlayerDef
{
    public enum eTargFilter
    {
        enemy,
        noself,
        all,
        ally,
    }

    public enum eTargetSort
    {
        eDefault,
        eNearest,
        eRandom,
        eFarest,
    }

    public const int MAINROLE_CLASS_START = 101;
    public const int MAINROLE_CLASS_END = 199;

    /// <summary>The act group that every character falls back to.</summary>
    public const int DEFAULT_EMPTYHAND_ACT = 100;
    public const int DEFAULT_MOVE_ACT = ActIds.Walk;
    public const int DEFAULT_MOVEFAST_ACT = ActIds.Run;

    /// <summary>The act group of a character who carries another.</summary>
    public const int GRAB_PLAYER_ACTTYPE = 101;

    /// <summary>Frames a second of acts, shakes and delays.</summary>
    public static float PLAYER_ANM_FPS;

    public static float DAM_REF;
    public static float DEFAULT_MATERIAL_OUTLINE_W;

    /// <summary>
    /// All skill slots except those of the tech ball and the usable items: attack, three combos, dodge, ultra.
    /// </summary>
    public static int[] arNonSkillItemSkillChain = null!;
    public static int nDodgeSkillPVEIdx;
    public static int nDodgeSkillPVPIdx;
    public static string[] arSkillTypeNames = null!;
    const float RadiansPerDegree = 0.017453292f;
    const int NotLookedUp = -1;

    static int s_PlayerLayer;
    static int s_PlayerBGLayer;

    static PlayerDef()
    {
        StaticState.Register(Reset);
        Reset();
    }

    static void Reset()
    {
        PLAYER_ANM_FPS = 50;
        DAM_REF = 2;
        DEFAULT_MATERIAL_OUTLINE_W = 0.003f;
        arNonSkillItemSkillChain =
        [
            (int)ePlayerSkillChain.attack,
            (int)ePlayerSkillChain.combo1,
            (int)ePlayerSkillChain.combo2,
            (int)ePlayerSkillChain.combo3,
            (int)ePlayerSkillChain.dodge2,
            (int)ePlayerSkillChain.ultra,
        ];
        nDodgeSkillPVEIdx = 600250;
        nDodgeSkillPVPIdx = 600251;
        arSkillTypeNames =
        [
            "",
            "攻击",
            "技能1",
            "技能2",
            "技能3",
            "觉醒",
            "科技球",
            "闪避",
            "援助",
            "援助",
            "防御",
            "道具1",
            "道具2",
            "道具3",
        ];
        s_PlayerLayer = NotLookedUp;
        s_PlayerBGLayer = NotLookedUp;
    }

    public static int PlayerLayer => LayerNumber(ref s_PlayerLayer, "Player");

    public static int PlayerBGLayer => LayerNumber(ref s_PlayerBGLayer, "PlayerBG");

    static int LayerNumber(ref int cached, string name)
    {
        if (cached < 0)
            cached = Layers.Number(name);
        return cached;
    }

    public static bool IsMainRoleClass(int cls) => cls is >= MAINROLE_CLASS_START and <= MAINROLE_CLASS_END;

    /// <summary>
    /// Whether the target passes an <see cref="eTargFilter"/> from the attacker's point of view; false if either is
    /// null or destroyed.
    /// </summary>
    public static bool CheckTargetFilter(GameSceneEntity? attacker, GameSceneEntity? target, int filter)
    {
        if (!attacker.IsAlive() || !target.IsAlive())
            return false;

        return filter switch
        {
            (int)eTargFilter.ally => attacker.GetTeam() == target.GetTeam(),
            (int)eTargFilter.all => true,
            (int)eTargFilter.noself => attacker != target,
            _ => attacker != target && attacker.GetTeam() != target.GetTeam(),
        };
    }

    /// <summary>Whether a <see cref="UstateAuroraTarget"/> of the caster includes the target.</summary>
    public static bool CheckAuroraTargetFilter(PlayerObj caster, PlayerObj target, int type) =>
        (UstateAuroraTarget)type switch
        {
            UstateAuroraTarget.ally => caster.GetTeam() == target.GetTeam(),
            UstateAuroraTarget.allyExceptSelf => caster.GetTeam() == target.GetTeam()
                && caster.GetID() != target.GetID(),
            UstateAuroraTarget.enemy => caster.GetTeam() != target.GetTeam(),
            UstateAuroraTarget.all => true,
            UstateAuroraTarget.allExceptSelf => caster.GetID() != target.GetID(),
            UstateAuroraTarget.self => caster.GetID() == target.GetID(),
            _ => false,
        };

    public static eTargetSort String2TargetSort(string text) =>
        text switch
        {
            "random" => eTargetSort.eRandom,
            "nearest" => eTargetSort.eNearest,
            "farest" => eTargetSort.eFarest,
            _ => eTargetSort.eDefault,
        };

    public static int String2AuroraTargetType(string text, int def) =>
        text.ToLowerInvariant() switch
        {
            "ally" => (int)UstateAuroraTarget.ally,
            "allynoself" => (int)UstateAuroraTarget.allyExceptSelf,
            "enemy" => (int)UstateAuroraTarget.enemy,
            "all" => (int)UstateAuroraTarget.all,
            "allnoself" => (int)UstateAuroraTarget.allExceptSelf,
            "self" => (int)UstateAuroraTarget.self,
            _ => def,
        };

    /// <summary>Whether the character stands or poses in this <see cref="ePlayerState"/>.</summary>
    public static bool IsStandState(int state) => (ePlayerState)state is ePlayerState.stand or ePlayerState.pose;

    /// <summary>Whether the character walks or runs in this <see cref="ePlayerState"/>.</summary>
    public static bool IsMoveState(int state) => (ePlayerState)state is ePlayerState.move or ePlayerState.movefast;

    /// <summary>Whether the character is hurt, lying, getting up or dead in this <see cref="ePlayerState"/>.</summary>
    public static bool IsPassiveState(int state) =>
        (ePlayerState)state
            is ePlayerState.groundlie
                or ePlayerState.standup
                or ePlayerState.hurtback
                or ePlayerState.hurtfly
                or ePlayerState.hurtlie
                or ePlayerState.hurtgrab
                or ePlayerState.dead
                or ePlayerState.deadlie;

    public static bool IsAttackReadyState(int state) => IsStandState(state) || IsMoveState(state);

    /// <summary>Whether this <see cref="ePlayerState"/> performs a skill other than the defence.</summary>
    public static bool IsAttackState(int state) =>
        (ePlayerState)state is >= ePlayerState.skill0 and <= ePlayerState.skill8;

    /// <summary>The <see cref="ePlayerState"/> of an act: the two leading digits of its number.</summary>
    public static int StateParamToState(int param) => param / (param < 1000 ? 10 : 100);

    /// <summary>Whether a skill of this <see cref="ePlayerSkillChain"/> is started by a button.</summary>
    public static bool IsActiveSkillType(int type) =>
        (ePlayerSkillChain)type is >= ePlayerSkillChain.attack and <= ePlayerSkillChain.usableitem6;

    public static string SkillTypeToName(int type) =>
        (uint)type < (uint)arSkillTypeNames.Length ? arSkillTypeNames[type] : "";

    // A face is an angle on the ground: 0 looks along +z, 90 along +x. Angles beyond a full turn are allowed.
    public static float NegativeFace(float face) => Wrap360(face + 180);

    public static Vector3 Face2Dir(float face)
    {
        var (sin, cos) = MathF.SinCos(face * RadiansPerDegree);
        return new(sin, 0, cos);
    }

    public static float Dir2Face(float x, float z) => Heading.Of(x, z);

    /// <summary>The turn in degrees from the second face to the first, between -180 and 180.</summary>
    public static float DeltaFace(float face1, float face2) => Wrap360(face1 - face2 + 180) - 180;

    public static float DeltaFaceAbs(float face1, float face2) => MathF.Abs(DeltaFace(face1, face2));

    static float Wrap360(float t) => Math.Clamp(t - MathF.Floor(t / 360) * 360, 0, 360);
}
