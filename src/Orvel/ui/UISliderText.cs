namespace Orvel;

public partial class UISliderText : Component
{
}
