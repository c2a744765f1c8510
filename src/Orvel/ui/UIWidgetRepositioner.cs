namespace Orvel;

public partial class UIWidgetRepositioner : Component
{
}
