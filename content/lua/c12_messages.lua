-- What is shown above all screens: gained items, rising lines, and the small cards of items and enemies.

Class("UIHudMsgLua", View)

local CardGap = 16
local GainSeconds = 3
local Gold = {r = 1, g = 0.78, b = 0.35, a = 1}

-- The script object of the form ui/UIHudMsg; nil while the scene has not loaded it. The lobby loads it at its start,
-- other scenes when they first need it.
local function hud()
  return UI.GetScriptClass(UI.HUDInfo.goUIInfo)
end

-- Hides the small card when a screen opens or closes: the card belongs to the screen that opened it. The banner of a
-- new level goes when a popup opens, whose title it would cover.
UIFormEventNotifier.AddLuaListener(function(event)
  if not hud() then return end
  hud():HideMiniInfo()
  if event.active and event.active.nModalLayer > 0 then hud().banner.Node.Active = false end
end, nil)

-- A short line of good news that rises and fades.
function Cheer(text)
  hud().rising:ShowMsg(text, Gold)
end

-- Tells the player that something was carried out. The text appears where refusals do, but in another colour.
function TellSuccess(text)
  UI.HUDInfo:ShowNotifyMsg(text, ClientSettings.clNotifyMsg)
end

-- What UseUpUnseen has noted: for each kind of item, how many, and in which frame.
local usedUp = {}

-- Keeps items out of the notice about this frame's gains, since they were bought only to be used up at once.
function UseUpUnseen(kind, count)
  usedUp[kind] = {count = count, frame = Clock.Frame}
end

-- Shows the last row of gains longer than the client would. The rows before it get the client's own time (see
-- UIHUDGainIcon). Otherwise they would fall far behind a player who buys one thing after the other.
local function stretchLastGain(rows)
  for row, place in each(rows) do
    row.fTotalTime = place == rows.Count - 1 and GainSeconds or 1 + 0.3 * row.lstItem.Count
  end
end

-- The client calls this with what a push has brought into the bag, outside battles.
UIGainAwardsLua = {}

function UIGainAwardsLua.ShowItems(items, event)
  if not hud() then return end
  local gains = {}
  for i = 0, items.Count - 1 do
    local item, used = items[i], usedUp[items[i].idx]
    local left = used and used.frame == Clock.Frame and item.num - used.count or item.num
    if left > 0 then gains[#gains + 1] = ItemIdxNumPair.new(item.idx, left) end
  end
  if #gains == 0 then return end
  hud().gains:ShowGainList(gains)
  stretchLastGain(hud().gains.qBatches)
  Sound.GameAudioMgr:TriggerSimple("GoldPick")
end

local function hasTip()
  return UISideTip.sInst ~= nil and UISideTip.sInst.Node.Active
end

-- Hides the server's announcements while a refusal or the banner of a new level stands in their place, and while a tip
-- is to be read. Called when one of the three appears or goes.
function UIHudMsgLua:OnNoticeChanged()
  local announcements = UISystemBroadcast.Instance
  if IsAlive(announcements) then
    local covered = self.notify.Node.Active or self.banner.Node.Active or hasTip()
    announcements.Node:Get(CanvasGroup).Alpha = covered and 0 or 1
  end
end

-- Shows a short text at the side.
function ShowTip(text)
  UISideTip.ShowTip(text)
  hud():OnNoticeChanged()
  When(function() return not hasTip() end, function()
    if hud() then hud():OnNoticeChanged() end
  end)
end

-- Whether a notice, a banner or gained items are on the screen.
function UIHudMsgLua:IsBusy()
  return self.notify.Node.Active or self.banner.Node.Active or self.gains.bIsShowing
end

-- Whether the player is in the hall and has nothing to read there.
function IsHallQuiet()
  local ui = Lobby.UI
  if not ui or not ui.mLuaClass.progress:GetScriptClass().hasToldAll then return false end
  if ui:GetActiveForm() or UIMessageBox.IsActive() or Guide.IsRunning() then return false end
  return not hasTip() and hud() ~= nil and not hud():IsBusy()
end

-- Called by an item button whose click opens the small card.
function UIHudMsgLua:ShowItemMiniInfo(item, invoker)
  self:OpenCard(self.item, invoker)
  self.item:ShowItem(item)
  self.owned.Text = item.idx ~= Id.ITEM_EXP and "持有：" .. ItemCount(item.idx) or ""
end

-- Called when the player presses an enemy's card. When he releases it, HideMiniInfo is called.
function UIHudMsgLua:ShowNPCMiniInfo(idx, level, invoker)
  self:OpenCard(self.foe, invoker)
  self.foe:ShowNPC(idx, level, false)
end

-- Returns whether a card was shown, for HUDInfo.CloseUIMini.
function UIHudMsgLua:HideMiniInfo()
  local wasShown = self.mini.Node.Active
  self.mini.Node.Active = false
  return wasShown
end

-- Places the card above the widget that opens it, or below if there is no room, and within the screen's left and right
-- edges.
function UIHudMsgLua:OpenCard(content, invoker)
  self.mini.Node.Active = true
  self.item.Node.Active = content == self.item
  self.foe.Node.Active = content == self.foe

  local screen, card = self.mini.Rect, self.card.Rect
  local at = self.mini.Node:PointToLocal(invoker.Position)
  local reach = (invoker:Get(UiRect).Rect.height + card.height) / 2 + CardGap
  local roomX, roomY = (screen.width - card.width) / 2, (screen.height - card.height) / 2
  local y = at.y + reach <= roomY and at.y + reach or at.y - reach
  self.card.Node.LocalPosition = {x = math.max(-roomX, math.min(at.x, roomX)), y = y, z = 0}
end
