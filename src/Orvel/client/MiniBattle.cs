namespace Orvel;

public partial class MiniBattle : Battle
{
    public static MiniBattle? _Instance;
    public List<Player> lstTempPlayer = [];
}
