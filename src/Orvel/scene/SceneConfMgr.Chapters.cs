namespace Orvel;

public sealed partial class SceneConfMgr
{
    /// <summary>A chapter with the rows of its stages.</summary>
    public sealed class ChapterConfDetailed(SceneChapterBase chconf)
    {
        public SceneChapterBase chconf = chconf;
        public readonly List<SceneBaseRow> lstPVE = [];

        public int Count => lstPVE.Count;

        public SceneBaseRow? At(int i) => lstPVE.ElementAtOrDefault(i);
    }

    public readonly List<ChapterConfDetailed> lstChapterDetail = [];

    /// <summary>
    /// Fills <see cref="lstChapterDetail"/>. Scripts call this once the server has sent the table of stages. If a stage
    /// of a chapter is missing there, the chapter ends before it.
    /// </summary>
    public void CachePVEChapterDetail()
    {
        lstChapterDetail.Clear();
        foreach (var chapter in mSceneChpt)
        {
            var detail = new ChapterConfDetailed(chapter);
            for (int i = chapter.startscene; i <= chapter.endscene; i++)
            {
                if (GetSceneConf(i) is not { } row)
                    break;

                detail.lstPVE.Add(row);
            }
            lstChapterDetail.Add(detail);
        }
    }

    public SceneChapterBase? GetChapterByIdx(int idx) => mSceneChpt.Find(chapter => chapter.idx == idx);

    public SceneChapterBase? GetChapterBySerial(int cate, int serial) =>
        mSceneChpt.Find(chapter => chapter.cate == cate && chapter.serial == serial);

    public List<SceneChapterBase> GetAllChapters() => mSceneChpt;

    public int MaxChapterSerial() => mSceneChpt.LastOrDefault()?.serial ?? 0;

    public ChapterConfDetailed? GetChapterDetail(int cate, int sn) =>
        lstChapterDetail.Find(detail => detail.chconf.cate == cate && detail.chconf.serial == sn);

    /// <summary>
    /// The stages of the chapter with this <see cref="SceneChapterBase.serial"/> in its category; empty when there is
    /// none.
    /// </summary>
    public List<SceneBaseRow> GetPVEByChapter(int scenecate, int chpt_idx) =>
        GetChapterDetail(scenecate, chpt_idx)?.lstPVE ?? [];

    public List<ChapterConfDetailed> GetAllChapterByCate(int cate) =>
        lstChapterDetail.FindAll(detail => detail.chconf.cate == cate);

    public SceneChapterBase? GetChapterByPVE(int pveidx) =>
        lstChapterDetail
            .Find(detail => pveidx >= detail.chconf.startscene && pveidx < detail.chconf.startscene + detail.Count)
            ?.chconf;
}
