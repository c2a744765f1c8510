/*
 * Holds the effects of one state, each starting at its own frame.
 */
namespace Orvel;

public partial class PetStateConf
{
    public readonly List<PetEffectConf> lstEff = [];
}
