namespace Orvel;

public partial class MailConfMgr : Singleton<MailConfMgr>
{
}
