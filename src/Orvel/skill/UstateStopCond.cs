namespace Orvel;

public partial struct UstateStopCond
{
}
