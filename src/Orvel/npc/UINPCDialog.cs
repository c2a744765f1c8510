namespace Orvel;

public partial class UINPCDialog : UIForm
{
}
