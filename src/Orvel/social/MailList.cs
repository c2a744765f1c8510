namespace Orvel;

public partial class MailList
{
}
