namespace Orvel;

public partial class UIGameDragDropMgr
{
}
