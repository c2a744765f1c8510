namespace Orvel;

public partial class UIFormLua : UIForm
{
}
