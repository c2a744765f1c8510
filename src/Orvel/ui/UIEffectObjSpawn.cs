/*
 * Holds an effect's path and start flag; UIMixtureControl calls PlayEffect on it when its bar
 * fills.
 */
namespace Orvel;

public partial class UIEffectObjSpawn
{
    public string sEffectPath = "";
    public bool bAutoStartEffect = true;
    public Canvas? plRenderQueueRef;
    public int nRenderQueueDelta = 1;
}
