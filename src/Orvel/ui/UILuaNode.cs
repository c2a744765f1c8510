namespace Orvel;

public partial class UILuaNode : Component
{
}
