/*
 * Holds the integer def_ref, which stays 0 until assigned.
 */
namespace Orvel;

public partial class LvlConf
{
    public int def_ref;
}
