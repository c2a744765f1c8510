/*
 * Stores the time of a timed action in a struct, copied on assignment.
 */
namespace Orvel;

public partial struct SceneObjTimeActionConf
{
    public float fTime;
}
