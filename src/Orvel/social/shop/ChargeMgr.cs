/*
 * Starts a real-money purchase for a shop row by handing its platform product to
 * PlatformInterface. RequestCharge needs a current gate and a row of the ChargeClient table for
 * the shop row's id on this sales channel, and sends the buyer along as encoded text. The table is
 * parsed on first use and kept in a static list, which the callback registered with StaticState
 * sets back to null.
 */
using System.Text;

namespace Orvel;

/// <summary>Starts purchases for real money on the platform.</summary>
public sealed class ChargeMgr
{
    /// <summary>The name and id that the platform has for a row of the shop, on one sales channel.</summary>
    public sealed class ChargeClientConf
    {
        public int idx;
        public string channel = "";
        public string product = "";
        public int goodsId;
    }

    static List<ChargeClientConf>? products;

    static ChargeMgr() => StaticState.Register(() => products = null);

    /// <summary>
    /// Never null for callers: the first access, or the first after a reset, parses the table.
    /// </summary>
    public static List<ChargeClientConf> lstProduct
    {
        get
        {
            if (products == null)
                ParseChargeNames();
            return products!;
        }
    }

    /// <summary>
    /// Replaces the whole list, so calling it again rereads the table without doubling rows.
    /// </summary>
    public static void ParseChargeNames()
    {
        products = [];
        foreach (var line in LocalTable.NewTableFromConfigFile("ChargeClient", false).lstLines)
            products.Add(
                new()
                {
                    idx = line.GetContentInt(0, 0),
                    channel = line.GetContent(1),
                    product = line.GetContent(2),
                    goodsId = line.GetContentInt(3, 0),
                }
            );
        LogMgr.Log(LogMgr.LOG_DEVELOPER, $"ChargeClient lines:{products.Count}");
    }

    /// <summary>
    /// The same idx may occur once per channel. Among duplicates the first row wins, and null means
    /// that this channel has no product for it.
    /// </summary>
    public static ChargeClientConf? GetChargeClientConf(int idx) =>
        lstProduct.Find(row => row.idx == idx && row.channel == AppConfig.GameZoneName);

    public static void RequestCharge(ItemMallRow item_mall)
    {
        if (GameServerMgr.Instance.mCurGate is not { } gate)
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, "Charge!!!! No server!!");
        else if (GetChargeClientConf(item_mall.Id) is not { } product)
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, "Charge!!!! No conf!!");
        else
            PlatformInterface.DoConsume(
                product.product,
                product.goodsId,
                item_mall.SrcNum,
                1,
                Buyer(product, gate),
                ClientSettings.sPayCallBack
            );
    }

    /// <summary>
    /// The buyer as Base64 of a JSON text. The payment service expects exactly this text, blanks included.
    /// </summary>
    static string Buyer(ChargeClientConf product, GameGateInfo gate)
    {
        // The account is written as a JSON value, so the template below puts no quotes around it.
        var account = new JsonWriter().Value(UserFunc.CurUser?.src?.Account ?? "");
        string json =
            $$"""{"uid":{{account}}, "rid":{{UserFunc.CurUserID}}, "idx":{{product.idx}}, "server":{{gate.id}}}""";
        return Convert.ToBase64String(Encoding.UTF8.GetBytes(json));
    }
}
