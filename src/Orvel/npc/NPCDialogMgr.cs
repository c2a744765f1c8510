namespace Orvel;

public partial class NPCDialogMgr : Singleton<NPCDialogMgr>
{
}
