namespace Orvel;

/// <summary>Constants and small rules about characters that the whole fight shares. Scripts may change the values that are no constants.</summary>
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
    public const int DEFAULT_EMPTYHAND_ACT = 100;
    public const int DEFAULT_MOVE_ACT = 110;
    public const int DEFAULT_MOVEFAST_ACT = 120;
    public const int GRAB_PLAYER_ACTTYPE = 101;

    /// <summary>Frame counts of acts, shakes and delays are divided by it to give seconds.</summary>
    public static float PLAYER_ANM_FPS;
    public static float DAM_REF;
    public static float DEFAULT_MATERIAL_OUTLINE_W;

    /// <summary>Chains that every character has apart from its usable items: attack, three combos, dodge, ultra.</summary>
    public static int[] arNonSkillItemSkillChain = null!;
    public static int nDodgeSkillPVEIdx;
    public static int nDodgeSkillPVPIdx;
    public static string[] arSkillTypeNames = null!;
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
        arNonSkillItemSkillChain = [1, 2, 3, 4, 7, 5];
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
        s_PlayerLayer = s_PlayerBGLayer = -1;
    }

    public static int PlayerLayer => s_PlayerLayer >= 0 ? s_PlayerLayer : s_PlayerLayer = Layers.Number("Player");
    public static int PlayerBGLayer =>
        s_PlayerBGLayer >= 0 ? s_PlayerBGLayer : s_PlayerBGLayer = Layers.Number("PlayerBG");

    public static bool IsMainRoleClass(int cls) => cls is >= MAINROLE_CLASS_START and <= MAINROLE_CLASS_END;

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

    // The numbers are those of the character states: 10 stand, 11 move, 12 movefast, 13 groundlie, 14 standup, 16 pose,
    // 20 to 28 skills, 30 hurtback, 31 hurtfly, 32 hurtlie, 33 dead, 35 hurtgrab, 39 deadlie.
    public static bool IsStandState(int state) => state is 10 or 16;

    public static bool IsMoveState(int state) => state is 11 or 12;

    public static bool IsPassiveState(int state) => state is 13 or 14 or >= 30 and <= 33 or 35 or 39;

    public static bool IsAttackReadyState(int state) => IsStandState(state) || IsMoveState(state);

    public static bool IsAttackState(int state) => state is >= 20 and <= 28;

    /// <summary>The state in the number of an act: its leading digits.</summary>
    public static int StateParamToState(int param) => param / (param < 1000 ? 10 : 100);

    public static bool IsActiveSkillType(int type) => type is >= 1 and <= 16;

    public static string SkillTypeToName(int type) =>
        (uint)type < (uint)arSkillTypeNames.Length ? arSkillTypeNames[type] : "";

    // A face is an angle on the ground: 0 looks along +z, 90 along +x. Any value will do, also beyond one turn.
    public static float NegativeFace(float face) => Wrap360(face + 180);

    public static Vector3 Face2Dir(float face)
    {
        var (sin, cos) = MathF.SinCos(face * 0.017453292f);
        return new(sin, 0, cos);
    }

    public static float Dir2Face(float x, float z) => Heading.Of(x, z);

    /// <summary>From the second face to the first, in [-180, 180).</summary>
    public static float DeltaFace(float face1, float face2) => Wrap360(face1 - face2 + 180) - 180;

    public static float DeltaFaceAbs(float face1, float face2) => MathF.Abs(DeltaFace(face1, face2));

    static float Wrap360(float t) => Math.Clamp(t - MathF.Floor(t / 360) * 360, 0, 360);
}
