namespace Orvel;

public partial struct ShatterTriangle
{
}
