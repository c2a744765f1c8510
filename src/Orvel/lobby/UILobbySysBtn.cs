namespace Orvel;

public partial class UILobbySysBtn : Component
{
}
