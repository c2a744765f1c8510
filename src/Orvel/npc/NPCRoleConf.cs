namespace Orvel;

public partial class NPCRoleConf
{
}
