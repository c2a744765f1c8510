/*
 * For the name "s/x", PlayerAI.Create adds this AI and sets sClassName to "x".
 */
namespace Orvel;

public partial class PlayerAI_Lua : PlayerAI
{
    public string sClassName = "";
    public string sUpdateFunc = "";
    public ScriptObject? mScriptObj;
}
