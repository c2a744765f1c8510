namespace Orvel;

// Decides which enemy drops what. When an NPC dies, the battle makes the drops that lstItemDropNPCSpecific lists for
// it; nothing in the client fills that list.
public sealed partial class ItemDropMgr
{
    /// <summary>What an NPC is to drop.</summary>
    public readonly record struct ItemDropByNPC(int nNPCSerial, int nItemIdx);

    /// <summary>An NPC that may be chosen to drop something. A greater weight makes that more likely.</summary>
    public sealed class NPCBrief
    {
        public int sn;
        public string npc_type = "";
        public int weight;
    }

    /// <summary>The weight of a strong enemy in its <see cref="NPCBrief"/>.</summary>
    public const int ELITE_NPC_WEIGHT = 3;

    /// <summary>The most pieces that drop for one fixed award.</summary>
    public const int MAX_SPLIT = 5;

    public readonly List<ItemDropByNPC> lstItemDropNPCSpecific = [];

    /// <summary>Items that are given out as fixed awards: bosses don't drop them.</summary>
    public readonly List<int> lstFixedDropIdx = [];

    /// <summary>Types of items that are omitted from the drops of bosses and from fixed awards.</summary>
    public readonly List<int> lstFilterClass = [4];

    /// <summary>Subclasses of items that are omitted from the drops of bosses and from fixed awards.</summary>
    public readonly List<int> lstFilterSubclass = [110];
    public bool bBossDropAlready;

    public void ProcDropOnNPCKill(PlayerObj? npc)
    {
        if (Battle.Cur == null || !npc.IsAlive())
            return;

        int serial = unchecked((int)npc.GetID());
        for (int i = 0; i < lstItemDropNPCSpecific.Count; i++)
        {
            if (lstItemDropNPCSpecific[i].nNPCSerial != serial)
                continue;

            SpawnItem(lstItemDropNPCSpecific[i].nItemIdx, npc.GetBeHitPos(), npc.GetFace());
            lstItemDropNPCSpecific.RemoveAt(i--);
        }
    }

    /// <summary>Drops a boss's rewards. Does so only once, until <see cref="bBossDropAlready"/> is reset.</summary>
    public void DoBossItemDrops(Vector3 pos, int nFace, ItemContainer rewards)
    {
        if (bBossDropAlready)
            return;

        for (int i = 0; i < rewards.Count; i++)
            if (rewards.At(i) is { } item && !lstFixedDropIdx.Contains(item.idx) && CanDrop(item.idx))
                SpawnItem(item.idx, pos, nFace);
        bBossDropAlready = true;
    }

    bool CanDrop(int idx) =>
        ItemBaseConf.Instance.Find(idx) is { } item
        && !lstFilterClass.Contains((int)item.Type)
        && !lstFilterSubclass.Contains(item.Subclass);

    /// <summary>
    /// The awards that a stage is certain to give when it is passed again. Each piece is an entry of its own, up to
    /// <see cref="MAX_SPLIT"/> for each award. Also adds the awards to <see cref="lstFixedDropIdx"/>.
    /// </summary>
    public List<ItemIdxNumPair> _GetFixedAwards(int scene)
    {
        var pieces = new List<ItemIdxNumPair>();
        foreach (var award in ItemGroupConf.Instance.GetItemsForEvent1(EVENT_SCENE_PASS_N, scene))
        {
            if (award.tag?.Contains("rate") == true || !CanDrop(award.idx))
                continue;

            for (long i = Math.Min(award.num, MAX_SPLIT); i > 0; i--)
                pieces.Add(new(award.idx, 1));
            lstFixedDropIdx.Add(award.idx);
        }
        return pieces;
    }

    /// <summary>Deals the awards out to the NPCs, one drop for each piece.</summary>
    public void _RandomizeDrops(List<NPCBrief> npcs, List<ItemIdxNumPair>? awards, List<ItemDropByNPC> into)
    {
        var pieces = new List<int>();
        foreach (var award in awards ?? [])
        {
            pieces.Clear();
            _SplitInt((int)Math.Min(award.num, int.MaxValue), ClientSettings.nItemDropSplit, pieces);
            for (int i = 0; i < pieces.Count; i++)
            {
                if (_RandomizeNPC(npcs) is not { } npc)
                    return;

                into.Add(new(npc.sn, award.idx));
            }
        }
    }

    /// <summary>Splits a number into m pieces at most, of roughly the same size.</summary>
    public void _SplitInt(int n, int m, List<int> into)
    {
        if (n <= m)
        {
            for (int i = 0; i < n; i++)
                into.Add(1);
            return;
        }
        int before = 0;
        for (int i = 1; i <= m; i++)
        {
            // The random cuts may come in the wrong order.
            int cut = i == m ? n : Math.Max(before, Num.Round(Rng.Range(0.8f, 1f) * n / m * i));
            if (cut > before)
                into.Add(cut - before);
            before = cut;
        }
    }

    public NPCBrief? _RandomizeNPC(List<NPCBrief> npcs)
    {
        int sum = 0;
        foreach (var npc in npcs)
            sum += npc.weight;
        int drawn = npcs.Count > 0 ? Rng.Range(0, sum) : 0;
        foreach (var npc in npcs)
            if ((drawn -= npc.weight) < 0)
                return npc;
        return npcs.LastOrDefault();
    }
}
