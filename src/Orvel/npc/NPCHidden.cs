namespace Orvel;

public partial class NPCHidden : Player
{
}
