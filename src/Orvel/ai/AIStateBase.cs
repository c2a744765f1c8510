/*
 * Carries the eAIState value that the idle, move and attack states inherit.
 */
namespace Orvel;

public partial class AIStateBase
{
    public eAIState state;
}
