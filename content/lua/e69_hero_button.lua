-- A round button of the HUD with a hero's face and a cool-down: the assist's, and the one that switches heroes.

Class("HeroButton")

function HeroButton:Init(button)
  self.node = button.Node
  self.picture = self.node:Find("Picture"):Get(Image)
  self.coolDown = self.node:Find("CD"):Get(Image)
end

-- Shows the hero of that class; hides the button if the class is nil.
function HeroButton:ShowHero(class)
  self.node.Active = class ~= nil
  if class then
    UIUtils.SetAtlasAndSprite(self.picture, "Item/hero" .. class)
  end
end

-- "share" is the fraction of the cool-down that is left.
function HeroButton:ShowCoolDown(share)
  self.coolDown.Amount = math.max(share, 0)
end

-- Whether a press may have an effect now. This has to be checked because the button's key also works while a form or a
-- story covers the button, while the stage moves the hero, and in the close-up of an ultimate.
function HeroButton.MayAct()
  local battle = Battle.Cur
  local hero = battle:GetSelfPlayer()
  local runs = battle.IsRunning and not battle.bPauseAll and not battle.mHoldBattleLogic
  local overlay = EfOverlayRoot.GetCur()
  local isCovered = overlay and overlay:IsBGOpague()
  return runs and not isCovered and not hero.IsHPZero and hero.mInput.bEnableUIInput
end
