namespace Orvel;

public partial class NPCDialogMgr
{
}
