/*
 * Describes a state that SceneObj.SetState finds by id; enter and exit actions may be null,
 * meaning none.
 */
namespace Orvel;

/// <summary>One state of a scene object.</summary>
public sealed class SceneObjStateConf
{
    public int id;
    public float fHPRatioMax;
    public float fHPRatioMin;
    public SceneObjAnmConf AnmConf;
    public SceneObjActionConf[]? arAction_Enter;
    public SceneObjActionConf[]? arAction_Exit;
    public SceneObjTimeActionConf[] arTimeAction = [];
}
