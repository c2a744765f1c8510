namespace Orvel;

public partial class ResUpdateRecord : Singleton<ResUpdateRecord>
{
}
