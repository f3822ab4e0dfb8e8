/*
 * Sets the lengths and tips for three mail fields; only the title also has its characters checked.
 */
namespace Cinderhold;

// Validators for the fields of a mail.

public class MailContactNameInputValidator() : BuiltInValidator("MailContactName", 1, 200, "emailWrite007");

public class MailSendContentInputValidator() : BuiltInValidator("MailSendContent", 1, 500, "emailWrite008");

public class MailSendTitleInputValidator() : BuiltInValidator("MailSendTitle", 1, 20, "emailWrite013")
{
    /// <summary>
    /// The check is also true for an empty text.
    /// </summary>
    protected override string? FindFault(string text) => ValidationUtil.HaveInvalidCharOmmitSpace(text) ? "emailWrite014" : null;
}
