/*
 * Refers to the current mini scene, or null while there is none.
 */
namespace Orvel;

public partial class UI3DMiniSceneRoot : Component
{
    public UI3DMiniScene? mCurScene;
}
