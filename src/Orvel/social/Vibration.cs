namespace Orvel;

public partial class Vibration
{
}
