namespace Orvel;

public partial class NPCDialogAnmBG : Component
{
}
