namespace Orvel;

public partial class ShaderBaseRes
{
}
