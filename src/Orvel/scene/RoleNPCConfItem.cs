namespace Orvel;

public partial class RoleNPCConfItem
{
}
