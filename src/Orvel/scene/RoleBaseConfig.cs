namespace Orvel;

public partial class RoleBaseConfig
{
}
