namespace Orvel;

public partial class TestCollisionBox
{
}
