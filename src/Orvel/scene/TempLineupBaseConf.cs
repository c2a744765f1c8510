namespace Orvel;

public partial class TempLineupBaseConf
{
}
