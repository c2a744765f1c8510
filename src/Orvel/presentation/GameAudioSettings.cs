namespace Orvel;

public partial class GameAudioSettings
{
}
