namespace Orvel;

public partial class RoleNameGen : Singleton<RoleNameGen>
{
}
