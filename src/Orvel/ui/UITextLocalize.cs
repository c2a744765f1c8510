namespace Orvel;

public partial class UITextLocalize : Component
{
}
