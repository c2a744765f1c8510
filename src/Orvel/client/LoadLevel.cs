namespace Orvel;

public partial class LoadLevel : Component
{
    public static string sLevelName = "";
}
