namespace Orvel;

public partial class SceneChapterBase
{
}
