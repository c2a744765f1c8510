/*
 * Holds plain values only; the strings start empty, the numbers zero.
 */
namespace Orvel;

public partial class ChargeMgr
{
    public int idx;
    public string channel = "";
    public string product = "";
    public int goodsId;
}
