namespace Orvel;

public partial class NPCSceneObj : NPC
{
}
