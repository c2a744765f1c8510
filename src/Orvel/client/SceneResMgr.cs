/*
 * Holds a shared instance and two bundle folder names, empty by default.
 */
namespace Orvel;

public partial class SceneResMgr
{
    public static SceneResMgr? s_Instance;
    public string SCENE_BUNDLE_DIR = "";
    public string SCENEOBJ_BUNDLE_DIR = "";
}
