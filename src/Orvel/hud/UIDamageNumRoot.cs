namespace Orvel;

public partial class UIDamageNumRoot : Component
{
}
