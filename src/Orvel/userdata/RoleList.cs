namespace Orvel;

public partial class RoleList
{
}
