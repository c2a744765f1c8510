namespace Orvel;

public partial class UIResLoader
{
}
