/*
 * Connecting leads to Open or Failed; a lost link becomes Closed.
 */
namespace Vorn;

public enum LinkState
{
    Connecting,
    Open,
    Failed,
    Closed,
}
