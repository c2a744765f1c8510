namespace Orvel;

public partial class PlayerActAudio
{
}
