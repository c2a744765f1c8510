namespace Orvel;

public partial class PlayerBattleSkillMgr
{

    public partial class Listener
    {
    }

    public partial class CurSkillStatus
    {
        public PlayerSkillChain? chain;
        public bool bDoing;
        public bool bCanInterruptByMove;
        public bool bCanDoNext;
    }
}
