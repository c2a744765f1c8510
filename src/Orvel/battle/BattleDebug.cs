namespace Orvel;

/// <summary>Switches and drawings for those who build the game.</summary>
public partial class BattleDebug
{
    public static bool bHideActEff;

    public partial struct DebugBoxQ
    {
        public Vector3 vCenter;
        public Vector3 vExtend;
        public int nType;
    }
}
