/*
 * Declares a result record whose lists start empty.
 */
namespace Orvel;

public partial class BattleItemUtils
{

    public partial class RandomizedNewBufResult
    {
        public bool bIsFixedBuf;
        public List<BattleGain> lstBuf = [];
        public List<int> lstMutex = [];
        /// <summary>
        /// -1 is no valid list index, so check it before indexing.
        /// </summary>
        public int nRecommandIndex = -1;
    }
}
