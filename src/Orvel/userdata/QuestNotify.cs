namespace Orvel;

public partial class QuestNotify
{
}
