namespace Orvel;

public partial class SceneInput
{
}
