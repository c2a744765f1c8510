namespace Orvel;

public partial class UICutScene : Component
{
    public UICutSceneEff? effCutScene;
}
