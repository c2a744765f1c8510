/*
 * Gives a zone separate fall handling for the own side and for enemies.
 */
namespace Orvel;

public partial class SceneFallZone : SceneZone
{
    public eSceneFallProc mFallProcSelf;
    public eSceneFallProc mFallProcEnemy;
}
