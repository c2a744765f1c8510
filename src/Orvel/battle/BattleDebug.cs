namespace Orvel;

public partial class BattleDebug
{

    public partial struct DebugBoxQ
    {
        public Vector3 vCenter;
        public Vector3 vExtend;
        public int nType;
    }
}
