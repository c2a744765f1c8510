namespace Orvel;

public partial class GUIUpdateSettings : Component
{
}
