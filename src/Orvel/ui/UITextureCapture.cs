namespace Orvel;

public partial class UITextureCapture : Component
{
}
