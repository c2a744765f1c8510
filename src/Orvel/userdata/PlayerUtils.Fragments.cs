namespace Orvel;

// Fragments of items, and playing cards. A card is sent as one byte.
public static partial class PlayerUtils
{
    /// <summary>How many fragments it takes to make or improve an item, and how many the player has.</summary>
    public sealed class RoleFragQuery
    {
        /// <summary>-1 when the fragments have a recipe, else 0.</summary>
        public int cls;

        /// <summary>Whether the fragments make a new item, rather than improve one that the player has.</summary>
        public bool bIsCombine;
        public UpgradeBaseRow? upgrade;
        public ItemTransformRow? trans;
        public int reqnum;
        public long curnum;
        public bool isCanCombine => curnum >= reqnum;
    }

    public sealed class PokerCard
    {
        public int number;
        public int color;
    }

    public static List<PokerCard> GetThePickedCard(byte[] bytes) =>
        [.. bytes.Select(card => new PokerCard { number = card & 15, color = card >> 4 })];

    public static RoleFragQuery QueryCombineItemByFragItem(int idx)
    {
        if (RecipeOf(idx) is not { } recipe)
            return new();

        return new()
        {
            cls = -1,
            curnum = UserFunc.ItemPackage?.GetItemNum(idx) ?? 0,
            bIsCombine = true,
            trans = recipe,
            reqnum = recipe.SrcNumA,
        };
    }

    public static RoleFragQuery QueryTechBallFragByFragItem(int idx, int upgradeType)
    {
        var query = QueryCombineItemByFragItem(idx);
        if (query.trans is not { } recipe || UserFunc.ItemPackage?.FindByIdx(recipe.DstIdxA) is not { } owned)
            return query;

        query.bIsCombine = false;
        query.trans = null;
        query.upgrade = ItemUpgradeConf.Instance.GetUpgradeConf(recipe.DstIdxA, upgradeType, owned.GetLvl(upgradeType));
        query.reqnum = query.upgrade?.CostFixNumA ?? 0;
        return query;
    }

    static ItemTransformRow? RecipeOf(int fragment) =>
        ItemTransformConf.Instance.GetConfBySrcItem(fragment, (int)ClientDef.eItemTransformType.ITEMTRANS_COMBINE);
}
