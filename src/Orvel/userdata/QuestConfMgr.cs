namespace Orvel;

public partial class QuestConfMgr
{
}
