namespace Orvel;

public partial class GuideTextAndAudioConf
{
}
