namespace Cinderhold;

public partial class PlatformFacade
{
    public enum ResponseErrorLevel
    {
        /// <summary>The request succeeded, or the player canceled it.</summary>
        CanIgnore = 0,
        /// <summary>The request did not reach the server and can be repeated.</summary>
        CanRewind = 1,
        /// <summary>The server or the store refused the request.</summary>
        Fatal = 2,
    }

    /// <summary>The account platforms as scripts name them.</summary>
    public enum UserBindPlatform
    {
        Invalid = -1,
        Tourist = 0,
        Facebook = 1,
        Google = 2,
        Quenmoor = 3,
        GameCenter = 4,
        Unknown = 999,
    }

    public delegate void PlatformRequestDelegate(ResponseMessage message);

    /// <summary>The result of a request to the platform.</summary>
    public class ResponseMessage(bool succ, ResponseErrorLevel errorLevel, string? data, bool isKey = false, int responseCode = 0, string? title = null)
    {
        public bool succ = succ;
        public ResponseErrorLevel errorLevel = errorLevel;
        public int responseCode = responseCode;
        public string? title = title;
        private readonly string? _data = data;
        private readonly bool _isKey = isKey;

        public string? data => succ ? _data : null;
        public string? error => succ ? null : _isKey ? Language.GetContent(_data) : _data;
    }

    /// <summary>The data of one purchase, from the caller.</summary>
    public class PayData
    {
        public string? appUid;
        public string? productName;
        public string? productId;
        public int productNum;
        public string? appUsername;
        public string? orderId;
        public float moneyAmount;
        public string? priceId;
        public bool isSubscription;
        public string? serverMoneyAount;
        public int cityLevel;
        public string? transactionId;
        public object? extData;
        public string? productIdSuffix;
        public bool skipOrder;
    }
}
