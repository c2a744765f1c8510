/*
 * Holds the settings from which PlayerAI.StartBuiltInAI chooses and tunes a brain.
 */
namespace Orvel;

public partial class AIParam
{
    public string id = "";
    public string brain = "";
    public int nBornState;
    /// <summary>
    /// At 0 or below, StartBuiltInAI leaves the AI's own interval unchanged.
    /// </summary>
    public float fUpdateInterval;
}
