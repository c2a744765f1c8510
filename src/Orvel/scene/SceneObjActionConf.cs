/*
 * Describes an action by type, content id and text; a default value has null strings.
 */
namespace Orvel;

public partial struct SceneObjActionConf
{
    public string? sType;
    public int nContentID;
    public string? sContent;
}
