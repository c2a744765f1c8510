/*
 * Describes a state with a range of HP ratios and actions for entering, leaving and set times.
 */
namespace Orvel;

public partial class SceneObjStateConf
{
    public int id;
    public float fHPRatioMax;
    public float fHPRatioMin;
    public SceneObjActionConf[] arAction_Enter = [];
    public SceneObjActionConf[] arAction_Exit = [];
    public SceneObjTimeActionConf[] arTimeAction = [];
}
