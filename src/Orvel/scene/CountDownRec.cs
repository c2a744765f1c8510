/*
 * Pairs an id with a time, both zero in a new record.
 */
namespace Orvel;

public partial class CountDownRec
{
    public int id;
    public float time;
}
