/*
 * Numbers four trigger states from none, 0, to ended, 3.
 */
namespace Orvel;

public enum eBLLTriggerStatus
{
    none = 0,
    listen = 1,
    execute = 2,
    ended = 3,
}
