/*
 * Declares the data that item cost, upgrade and transform queries carry, beside one static
 * selection shared by all callers.
 */
namespace Orvel;

public static partial class PlayerItemUtils
{
    public static int choosedDim;

    public partial class ItemCostCalc
    {
        public int idx;
        public long reqnum;
        public long curnum;
        public bool unique;
        public Item? item;
        /// <summary>
        /// Nests the same type, so a cost can hold further costs.
        /// </summary>
        public List<PlayerItemUtils.ItemCostCalc> lstCost = [];
        public long lTargetID;
    }

    public partial class ItemUpgradeQuery
    {
        public int uptype;
    }

    public partial class ItemTransformQuery
    {
        public int nMaxTimes;
        public int nTimes;
    }
}
