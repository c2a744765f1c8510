namespace Orvel;

public partial class GuideTextAndAudioConfig
{
}
