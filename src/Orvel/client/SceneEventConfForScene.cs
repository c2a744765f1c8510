namespace Orvel;

public partial class SceneEventConfForScene
{
}
