namespace Orvel;

public partial class UICutSceneEff : Component
{
    public float fUICutSceneEnterTime;
    public float fUICutSceneExitTime;
}
