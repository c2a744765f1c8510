namespace Orvel;

public partial class UILabelTypeWriter : Component
{
}
