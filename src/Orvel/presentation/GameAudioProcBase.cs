/*
 * Links a sound process to its definition, which is null until assigned.
 */
namespace Orvel;

public partial class GameAudioProcBase
{
    public GameAudioProcConf? mConf;
}
