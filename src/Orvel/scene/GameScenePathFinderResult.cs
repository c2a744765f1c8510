namespace Orvel;

public partial class GameScenePathFinderResult
{
    public bool bSucc;
    public List<Vector2> lstPos = [];
}
